using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Economy;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>In a level, whoever sells something opens the store when the player talks to him.</summary>
public sealed class ShopKeeper : IDisposable
{
    private readonly InputSystem _input;
    private readonly IWindowHandler _windowHandler;

    public ShopKeeper(InputSystem input, IWindowHandler windowHandler)
    {
        (_input, _windowHandler) = (input, windowHandler);
        input.OnMrCaoShop += Open;
    }

    public void Dispose() => _input.OnMrCaoShop -= Open;

    private void Open() => _windowHandler.OpenWindow(WindowType.Shop, ShopPanel.None);
}
