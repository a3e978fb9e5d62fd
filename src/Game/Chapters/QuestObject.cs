/*
 * Marks a scene object with a kind and a used state, and passes its contacts, disabling and
 * destruction on as events, so that a quest can follow it from outside.
 */
using Engine;
using Engine.Physics;
using GoldenApples.Controls;

namespace GoldenApples.Chapters;

/// <summary>
/// Names are part of text keys: for a thing without an item, Quest.Fetch turns HayBale into
/// TASK_HAYBALE, so renaming a member changes the term it looks up.
/// </summary>
public enum QuestObjectType
{
    Other = 0,
    Box = 1,
    HayBale = 2,
    CowDung = 3,
    GreenCrystal = 4,
}

public enum QuestObjectStatus
{
    NotUsed = 0,
    Used = 1,
}

/// <summary>Marks a thing that quests ask for.</summary>
public sealed class QuestObject(QuestObjectType type = QuestObjectType.Other) : Component, IGrabable, IContactEnter
{
    public event Action<Contact>? CollisionEnter;

    public event Action? Disabled;

    public event Action? Destroyed;

    public QuestObjectType QuestObjectType => type;

    /// <summary>Used up once it has served; it serves anew whenever it appears again.</summary>
    public QuestObjectStatus QuestObjectStatus { get; set; }

    /// <summary>
    /// Unlike the status, this isn't reset in OnEnable, so whoever forbids grabbing has to allow it
    /// again.
    /// </summary>
    public bool IsGrabAllowed { get; set; } = true;

    public SceneObject gameObject => Object;

    public Body? Rigidbody => Object.Get<Body>();

    public void Grab()
    {
    }

    public void Throw()
    {
    }

    public void ContactEnter(in Contact contact) => CollisionEnter?.Invoke(contact);

    protected override void OnEnable() => QuestObjectStatus = QuestObjectStatus.NotUsed;

    protected override void OnDisable() => Disabled?.Invoke();

    protected override void OnDestroy() => Destroyed?.Invoke();
}
