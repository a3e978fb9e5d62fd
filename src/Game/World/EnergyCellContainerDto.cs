namespace GoldenApples.World;

/// <summary>The energy cells that were spent.</summary>
public struct EnergyCellContainerDto
{
    public List<EnergyCellStatusDto> EnergyCellsDto;
}

public struct EnergyCellStatusDto
{
    public string uid;
    public bool IsCollected;
}
