using Engine;

namespace GoldenApples.Controls;

/// <summary>Somebody who walks about in the house, and for whom doors open away from him.</summary>
public interface IInteractingEntity
{
    /// <summary>Any part of him; its object tells who and where he is.</summary>
    Component GetInfo();

    /// <summary>In too great a hurry for door handles: he runs against a shut door first.</summary>
    bool IsRushing => false;

    /// <summary>A shut door keeps him where he is, or doesn't any more.</summary>
    void Hold(bool isHeld)
    {
    }
}
