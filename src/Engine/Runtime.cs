using System.Collections.Concurrent;
using System.Diagnostics;
using Engine.Animation;
using Engine.Models;
using Engine.Navigation;

namespace Engine;

public sealed record RuntimeOptions
{
    /// <summary>Where saves and preferences live; null keeps preferences in memory.</summary>
    public string? DataFolder { get; init; }

    public string? AssetsFolder { get; init; }

    public int Seed { get; init; } = Environment.TickCount;

    public TimeProvider Wall { get; init; } = TimeProvider.System;

    /// <summary>Off for repeatable runs: a scene is then read within the call that asks for it.</summary>
    public bool LoadInBackground { get; init; }

    public TextWriter? LogOutput { get; init; }

    /// <summary>Shared with other runs in this process; null for a run that reads its own.</summary>
    public ReadModels? Models { get; init; }

    /// <inheritdoc cref="Models"/>
    public MeasuredGrounds? Grounds { get; init; }
}

/// <summary>One run of the engine: its clock, its scenes and its systems. Several can live in one process.</summary>
public sealed class Runtime : IDisposable
{
    // After a hitch the game goes on slower rather than in leaps.
    private const float LongestFrame = 0.1f;

    private readonly FrameContext _context = new();
    // Replaced, never changed: a system may be added while the others have their turns.
    private Module[] _modules = [];
    private readonly ConcurrentDictionary<Type, object> _singles = [];
    private double _unstepped;

    public Runtime(RuntimeOptions? options = null)
    {
        Options = options ?? new RuntimeOptions();
        Log = new Log(Options.LogOutput);
        Clock = new Clock(Options.Wall);
        Random = new Random(Options.Seed);
        Assets = new Assets(Options.AssetsFolder ?? Assets.FindFolder() ?? AppContext.BaseDirectory, Log);
        Preferences = new Preferences(
            Options.DataFolder is null ? null : Path.Combine(Options.DataFolder, "preferences.json"), Log);
        Waits = new Waits(Clock, Log);
        Loop = new CallbackLoop(this);
        Scenes = new SceneSet(this);
        // First of all systems, so that every other one sees the bones in place.
        Use(new Animations(this));
    }

    public RuntimeOptions Options { get; }

    public Log Log { get; }

    public Clock Clock { get; }

    public Random Random { get; }

    public Assets Assets { get; }

    public Preferences Preferences { get; }

    public Layers Layers { get; } = new();

    public InputState Input { get; } = new();

    public Waits Waits { get; }

    public SceneSet Scenes { get; }

    public bool IsClosing { get; private set; }

    /// <summary>The systems in the order of their turns.</summary>
    public IReadOnlyList<Module> Modules => _modules;

    internal CallbackLoop Loop { get; }

    /// <summary>Adds a system; systems take their turns in the order in which they were added.</summary>
    public T Use<T>(T module)
        where T : Module
    {
        _modules = [.. _modules, module];
        return module;
    }

    /// <summary>A system that was added with <see cref="Use{T}"/>, or null.</summary>
    public T? Find<T>()
        where T : class
    {
        foreach (var module in _modules)
        {
            if (module is T match)
            {
                return match;
            }
        }

        return null;
    }

    /// <summary>The run's one object of a type, made when it is first asked for. Any thread may ask.</summary>
    public T Single<T>()
        where T : class, new() => (T)_singles.GetOrAdd(typeof(T), static _ => new T());

    /// <summary>Runs one frame that took the given real time.</summary>
    public void Frame(float realSeconds)
    {
        using (Enter())
        {
            Clock.Advance(Math.Min(realSeconds, LongestFrame));
            foreach (var module in _modules)
            {
                module.Listen();
            }

            _context.Pump(Log);
            Steps();
            foreach (var module in _modules)
            {
                module.BeforeFrame();
            }

            Scenes.Update();
            Waits.Update();
            Loop.Frame(Clock.FrameSeconds);
            foreach (var module in _modules)
            {
                module.AfterFrame();
            }

            Loop.LateFrame(Clock.FrameSeconds);
            foreach (var module in _modules)
            {
                module.Present();
            }

            Input.EndFrame();
            Preferences.Update();
        }
    }

    /// <summary>Runs frames in real time until the run is closed.</summary>
    public void Run()
    {
        var last = Stopwatch.GetTimestamp();
        while (!IsClosing)
        {
            var now = Stopwatch.GetTimestamp();
            Frame((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
    }

    /// <summary>Ends the run after this frame. Any thread may ask.</summary>
    public void Close() => IsClosing = true;

    public void Dispose()
    {
        using var inside = Enter();
        Scenes.UnloadAll();
        Scenes.Kept.Unload();
        // Cancelled routines run their last lines.
        Waits.Update();
        _context.Pump(Log);
        for (var i = _modules.Length - 1; i >= 0; i--)
        {
            // One system's fault must not keep another from writing what it holds.
            Guard(_modules[i], static m => m.Dispose());
        }

        Preferences.Flush();
    }

    /// <summary>Until disposed, tasks awaited on this thread resume in the frame loop.</summary>
    public ContextScope Enter() => new(_context);

    /// <summary>Calls someone else's code; what it throws goes to the log, and the frame goes on.</summary>
    /// <param name="from">Whom the log names, if not the target.</param>
    /// <returns>False if it threw.</returns>
    public bool Guard<T>(T target, Action<T> call, object? from = null)
    {
        try
        {
            call(target);
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, from ?? target);
            return false;
        }
    }

    private void Steps()
    {
        _unstepped += Clock.FrameSeconds;
        // A hair's breadth of tolerance keeps 50 frames of 20 ms at 50 steps.
        while (_unstepped >= Clock.StepSeconds - 1e-6)
        {
            _unstepped -= Clock.StepSeconds;
            Clock.StepCount++;
            foreach (var module in _modules)
            {
                module.BeforeStep(Clock.StepSeconds);
            }

            Loop.Step(Clock.StepSeconds);
            foreach (var module in _modules)
            {
                module.Step(Clock.StepSeconds);
            }
        }

        Clock.StepFraction = Math.Clamp((float)(_unstepped / Clock.StepSeconds), 0, 1);
    }
}
