using System.Text.Json.Serialization;

namespace GoldenApples.Chapters;

/// <summary>The progress of one level scene, or of one chapter of missions.</summary>
public sealed class ChapterDataContainer
{
    public List<ChapterData> ChaptersData = [];

    public ChapterData? GetChapterData(string chapterName) => ChaptersData.Find(data => data.ChapterName == chapterName);

    /// <summary>A new one isn't added yet.</summary>
    public ChapterData GetChapterDataOrDefault(string chapterName) => GetChapterData(chapterName) ?? CreateDefaultChapterData(chapterName);

    public static ChapterData CreateDefaultChapterData(string chapterName) => new() { ChapterName = chapterName };

    /// <summary>Takes the place of the one with that name, if there is any.</summary>
    public void SetChapterData(string chapterName, ChapterData chapterData)
    {
        var place = ChaptersData.FindIndex(data => data.ChapterName == chapterName);
        if (place < 0)
        {
            ChaptersData.Add(chapterData);
        }
        else
        {
            ChaptersData[place] = chapterData;
        }
    }

    public void ResetChapterData(string chapterName) => SetChapterData(chapterName, CreateDefaultChapterData(chapterName));

    /// <summary>Counts as finished from now on. Stars that were earned before stay.</summary>
    public void UnlockChapterData(string chapterName, int stars)
    {
        var old = GetChapterData(chapterName);
        SetChapterData(chapterName, new ChapterData
        {
            ChapterName = chapterName, isFinished = true, stars = old?.stars ?? stars, rewardReceived = old is { rewardReceived: true },
        });
    }

    /// <summary>All are finished, and with stars.</summary>
    public bool IsAllCompleted() => IsAllOpen() && ChaptersData.TrueForAll(static data => data.stars > 0);

    public bool IsAllOpen() => ChaptersData.Count > 0 && ChaptersData.TrueForAll(static data => data.isFinished);
}

/// <summary>One chapter, or one mission.</summary>
public sealed class ChapterData
{
    public string ChapterName = "";
    public bool isFinished;
    public bool rewardReceived;
    public int stars;
    public float time;
    [JsonInclude] internal List<CustomPropery> _customProperties = [];
    public List<QuestData> QuestsData = [];

    public void SetCustomPropery(string name, string value)
    {
        var property = new CustomPropery { name = name, value = value };
        var place = _customProperties.FindIndex(p => p.name == name);
        if (place < 0)
        {
            _customProperties.Add(property);
        }
        else
        {
            _customProperties[place] = property;
        }
    }

    public string GetCustomPropery(string name, string deafultValue) =>
        _customProperties.FindIndex(p => p.name == name) is >= 0 and var place ? _customProperties[place].value : deafultValue;
}

public struct CustomPropery
{
    public string name;
    public string value;
}

public sealed class QuestData
{
    /// <summary>The quest's place in its chapter.</summary>
    public int QuestIndex;
    public bool isDone;

    /// <summary>How many hints the player has had for it. Nobody pays for one twice.</summary>
    public int hintsUsed;
}
