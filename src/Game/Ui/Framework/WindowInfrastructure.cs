using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Sound;

namespace GoldenApples.Ui;

/// <summary>What every view may use.</summary>
public sealed record WindowInfrastructure(CanvasSet Canvases, Tweener Tweens, Random Random, IAudioSystem AudioSystem);
