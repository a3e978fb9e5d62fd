using System.Numerics;
using Engine;

namespace GoldenApples.Inventory;

/// <summary>Reads what the unit was given or keeps; without it, the type's empty value.</summary>
public abstract class GetExternalProcessor<T> : Processor, IProcessor, IInputProcessor<string>, IOutputProcessor<T>
{
    public override void Invoke()
    {
        var (key, node) = (Given(this.GetData()), this.Node());
        this.SetData(node.ContainsExternal(key) ? node.GetExternal<T>(key) : default);
        this.NextInvoke();
    }
}

[InputNames("ExternalDataKey"), OutputNames("Float")]
public sealed class GetExternalFloatProcessor : GetExternalProcessor<float>;

[InputNames("ExternalDataKey"), OutputNames("Int")]
public sealed class GetExternalIntProcessor : GetExternalProcessor<int>;

[InputNames("ExternalDataKey"), OutputNames("Object")]
public sealed class GetExternalObjectProcessor : GetExternalProcessor<object>;

/// <summary>Without a value it gives no rotation at all, which isn't the same as none.</summary>
[InputNames("ExternalDataKey"), OutputNames("Quaternion")]
public sealed class GetExternalQuaternionProcessor : GetExternalProcessor<Quaternion>;

[InputNames("ExternalDataKey"), OutputNames("String")]
public sealed class GetExternalStringProcessor : GetExternalProcessor<string>;

[InputNames("ExternalDataKey"), OutputNames("Transform")]
public sealed class GetExternalTransformProcessor : GetExternalProcessor<SceneObject>;

[InputNames("ExternalDataKey"), OutputNames("Vector3")]
public sealed class GetExternalVector3Processor : GetExternalProcessor<Vector3>;

/// <summary>Keeps a value for the unit's other nodes and for whoever created it.</summary>
[InputNames("DataKey", "SaveData")]
public sealed class SetExternalDataProcessor : Processor, IProcessor, IInputProcessor<string, object>
{
    public override void Invoke()
    {
        var (key, data) = this.GetData();
        this.Node().SetExternal(Given(key), data);
        this.NextInvoke();
    }
}
