using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Enemies;

namespace GoldenApples.Skins;

/// <summary>A model of the neighbour that windows show.</summary>
public sealed class SkinModel(SceneObject holder, CharacterSkin body, Skin skin)
{
    public SceneObject Holder => holder;

    public CharacterSkin Body => body;

    public Skin CurrSkin => skin;

    /// <summary>How it looks as a whole: grey, see-through and so on.</summary>
    public Look Look => holder.Look();
}

/// <summary>Models that windows of one scene show, kept for the next time: a costume takes a moment to unpack.</summary>
public sealed class SkinsPool(Scene scene)
{
    private readonly List<SkinModel> _poolSkins = [];
    private SceneObject? _poolParent;

    /// <summary>An idle model of the skin, or a new one, below a place.</summary>
    public SkinModel Pop(Skin skin, SceneObject place)
    {
        var model = _poolSkins.Find(idle => idle.CurrSkin == skin);
        if (model is null)
        {
            model = Create(skin);
        }
        else
        {
            _poolSkins.Remove(model);
        }

        model.Holder.SetParent(place, keepWorldPose: false);
        (model.Holder.LocalPosition, model.Holder.LocalRotation, model.Holder.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        model.Holder.Active = true;
        return model;
    }

    public void Push(SkinModel? model)
    {
        if (model is null || model.Holder.IsDestroyed)
        {
            return;
        }

        model.Body.SetBaseTexture();
        model.Body.AnimatorController.Speed = 1;
        (model.Look.Hologram, model.Look.Saturation, model.Look.Opacity) = (null, 1, 1);
        model.Holder.SetParent(Idle, keepWorldPose: false);
        model.Holder.Active = false;
        _poolSkins.Add(model);
    }

    private SceneObject Idle => _poolParent ??= scene.Create(nameof(SkinsPool));

    private SkinModel Create(Skin skin)
    {
        var holder = scene.Create(skin.Id, Idle);
        var body = scene.Assemble(() => CharacterSkin.Dress(holder, skin.Model));
        body.AnimatorController.UsesRealTime = true;
        holder.SetLayerBelow(scene.Runtime.Layers[SkinStage.Layer]);
        return new SkinModel(holder, body, skin);
    }
}
