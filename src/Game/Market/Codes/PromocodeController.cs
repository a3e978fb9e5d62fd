using System.Security.Cryptography;
using System.Text;
using GoldenApples.Config;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GoldenApples.Market;

/// <summary>What codes there are. Each is kept as a hash, so that looking for it in the files spoils nothing.</summary>
public struct PromocodesData
{
    public PromocodeReward[] codes;
}

public struct PromocodeReward
{
    /// <summary>Of the code in capitals, by <see cref="PromocodeController.HashOf"/>.</summary>
    public string hash;
    public ItemData[] rewards;
}

/// <summary>Exchanges codes for presents, each once.</summary>
public sealed class PromocodeController(SavedRecord<PromocodesSaveData> saved, IConfigHolder config, Rewards rewards)
{
    private static readonly byte[] _salt = "Mr Cao's till"u8.ToArray();

    /// <summary>What the code is worth, or nothing if there is no such code or it was used.</summary>
    public IReadOnlyList<ItemData> Find(string code) => IsUsed(HashOf(code))
        ? []
        : [.. (Known.FirstOrDefault(known => known.hash == HashOf(code)).rewards ?? []).Select(rewards.Real)];

    /// <summary>Gives the presents. A second time there are none.</summary>
    public void ApplyPromocode(string code)
    {
        var presents = Find(code);
        if (presents.Count == 0)
        {
            return;
        }

        _ = saved.Save(new PromocodesSaveData
        {
            SaveData = [.. saved.Data.SaveData ?? [], new PromocodeSaveData { promocode = HashOf(code), isUsed = true }],
        });
        foreach (var present in presents)
        {
            rewards.Give(present, ItemId.HollinGift, ResourceAnalytics.ItemType.MainMenu);
        }
    }

    public static string HashOf(string code) =>
        Convert.ToHexStringLower(Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(code.Trim().ToUpperInvariant()), _salt, 2000, HashAlgorithmName.SHA256, 16));

    private PromocodeReward[] Known => config.Load<PromocodesData>("RemoteConfigs/" + nameof(PromocodesData)).codes;

    private bool IsUsed(string hash) => saved.Data.SaveData?.Exists(used => used.promocode == hash && used.isUsed) == true;
}
