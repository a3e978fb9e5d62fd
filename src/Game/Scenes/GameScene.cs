using Engine;
using GoldenApples.Composition;
using GoldenApples.Sound;

namespace GoldenApples.Scenes;

/// <summary>
/// One of the game's scenes. Its objects are put together first, so that its installer can bind them; then its services
/// start; then the objects receive what they ask for in a method marked <see cref="InjectAttribute"/>, and wake.
/// </summary>
public abstract class GameScene(Context app) : SceneSetup
{
    public sealed override void Build(Scene scene)
    {
        // The first object of a scene starts first and is destroyed last.
        var services = scene.Create("Services").Add(new SceneServices());
        var installer = Furnish(scene);
        var context = app.Child(new OwnScene(scene), new SoundInstaller(), installer);
        services.Context = context;
        scene.Inject = context.Inject;
    }

    /// <summary>Makes the scene's objects and returns the list of its services.</summary>
    protected abstract IInstaller Furnish(Scene scene);

    private sealed class OwnScene(Scene scene) : IInstaller
    {
        public void InstallBindings(Bindings bind)
        {
            bind.Instance(scene);
            // A mission's quests name things of the place it happens in, too.
            foreach (var list in scene.Runtime.Scenes.All.SelectMany(loaded => loaded.OfType<SceneObjectsMono>()))
            {
                bind.Instance(list);
            }
        }
    }
}

/// <summary>Gives a scene's services their turns and ends them after all other objects of the scene.</summary>
public sealed class SceneServices : Component, IFrame
{
    public Context Context { get; internal set; } = null!;

    public void Frame(float seconds) => Context.Tick(Runtime);

    protected override void OnStart() => Context.Initialize(Runtime);

    protected override void OnDestroy() => Context.Dispose();
}
