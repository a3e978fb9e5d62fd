using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;

namespace GoldenApples.Enemies;

/// <summary>A body on four legs, with clips of its own. What it has none for, it shows by the next best.</summary>
internal sealed class AnimalSkin(Animator animator) : IMoodSkin
{
    public static AnimalSkin AddTo(SceneObject animal, string model)
    {
        var (clips, graph) = (animal.Runtime.LoadModel(model, animal.Name).Clips, new AnimationGraph());
        foreach (var clip in clips)
        {
            graph.State(clip.Name);
        }

        return new AnimalSkin(animal.Add(new Animator(graph, clips)));
    }

    public float Play(string clip, float fade = 0.2f)
    {
        var found = Find(clip) ?? Find(clip switch { "Angry" => "Meow", "Electrocuted" => "Stunned", _ => "Idle" })!;
        animator.Play(found.Name, fade: fade);
        return found.Seconds;
    }

    /// <summary>Its clips say where it looks.</summary>
    public void LookAt(SceneObject? target)
    {
    }

    public void SetBaseTexture() => (animator.Object.Look().Frost, animator.Speed) = (0, 1);

    public void SetFreezeTexture() => (animator.Object.Look().Frost, animator.Speed) = (0.85f, 0);

    private Clip? Find(string name) => animator.Clips.FirstOrDefault(clip => clip.Name == name);
}
