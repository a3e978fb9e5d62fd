/*
 * Creates, orders and reuses window controllers, for WindowHandler to open. Create takes a pooled
 * controller or has the factory make one, which SetUp then gives a canvas, fills and initialises
 * once. Ordinary controllers stay in the pool even while open, whereas transient ones leave it
 * when opened and return through their Closed event. Dispose destroys the canvases of all windows
 * set up here.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Sound;

namespace GoldenApples.Ui;

public interface IWindowControllerFactory
{
    IWindowController CreateWindowController(WindowType type);
}

/// <summary>Makes windows ready to be opened, and keeps them for their next opening.</summary>
public sealed class WindowBuilder(IWindowControllerFactory controllerFactory, WindowInfrastructure windowInfrastructure) : IDisposable
{
    private readonly Dictionary<WindowType, List<IWindowController>> _controllerPool = [];
    private readonly List<Canvas> _canvases = [];

    public IWindowController Create(WindowType type, int topWindowOrder)
    {
        if (!_controllerPool.TryGetValue(type, out var reusable))
        {
            _controllerPool[type] = reusable = new List<IWindowController>(1);
        }

        var isNew = reusable.Count == 0;
        var controller = isNew ? controllerFactory.CreateWindowController(type) : reusable[0];
        var view = controller.View;
        // With a range of 1 and a top order of 5 the window gets 6; one that ignores sorting gets
        // 1.
        var order = view.OrderRange + (view.Has(WindowAttribute.IgnoreSort) ? 0 : topWindowOrder);
        if (isNew)
        {
            SetUp(controller, reusable, order);
        }
        else if (view.Has(WindowAttribute.AsTransient))
        {
            // Taken out while open, so that another opening of this type gets a controller of its
            // own.
            reusable.RemoveAt(0);
        }

        ((ScenarioViewPoolObject)view).OwnerPool.Take((ScenarioViewPoolObject)view);
        view.Canvas!.Order = order;
        view.Canvas.Visible = true;
        view.Canvas.TakesKeys = view.TakesKeys;
        view.OnPop();
        return controller;
    }

    /// <summary>Makes a window while the player waits anyway, so that it opens at once later.</summary>
    public void Prepare(WindowType type)
    {
        // Create adds the key too, so this does nothing for a type that has been asked for before.
        if (!_controllerPool.ContainsKey(type))
        {
            var controller = controllerFactory.CreateWindowController(type);
            var reusable = _controllerPool[type] = new List<IWindowController>(1);
            // The order is provisional; Create computes it again at each opening.
            SetUp(controller, reusable, controller.View.OrderRange);
            windowInfrastructure.Canvases.Refresh();
            controller.View.Canvas!.Visible = false;
        }
    }

    public void Dispose()
    {
        foreach (var canvas in _canvases)
        {
            windowInfrastructure.Canvases.Remove(canvas);
            canvas.Destroy();
        }
    }

    private void Sound(Button button)
    {
        if (button is BlockButton { IsSilent: false })
        {
            windowInfrastructure.AudioSystem.PlaySound(Clips.Button);
        }
    }

    private void SetUp(IWindowController controller, List<IWindowController> reusable, int order)
    {
        var view = controller.View;
        var canvas = new Canvas { Name = controller.Type.ToString(), Order = order, ButtonClicked = Sound };
        canvas.Children.Add((Element)view);
        windowInfrastructure.Canvases.Add(canvas);
        _canvases.Add(canvas);
        // The view's infrastructure is null until SetData, so Initialize must follow it; the
        // controller's Init comes last and finds the elements built.
        view.SetData(windowInfrastructure);
        view.Initialize();
        controller.Init();
        if (view.Has(WindowAttribute.AsTransient))
        {
            // Joins the pool only on closing, through a subscription made once that lasts for
            // later openings.
            controller.Closed += reusable.Add;
        }
        else
        {
            reusable.Add(controller);
        }
    }
}
