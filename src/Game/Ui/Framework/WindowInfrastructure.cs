using Engine.Tweens;
using Engine.Ui;
using GoldenApples.App.Sound;

namespace GoldenApples.Ui.Framework;

/// <summary>What every view may use.</summary>
public sealed record WindowInfrastructure(CanvasSet Canvases, Tweener Tweens, Random Random, IAudioSystem AudioSystem);
