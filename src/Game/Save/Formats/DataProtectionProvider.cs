using System.Security.Cryptography;
using System.Text;

namespace GoldenApples.Save;

/// <summary>The kind of key that a file names in its header.</summary>
public enum PassPhraseType : byte
{
    DeviceId = 0,
    UserId = 1,
}

/// <summary>The keys of enciphered saves.</summary>
public interface IDataProtectionProvider
{
    /// <summary>16 bytes, also the cipher's initialisation vector.</summary>
    byte[] GetSalt();

    /// <summary>The key to write a record of this type with.</summary>
    PassPhraseType GetPassPhraseType(Type type);

    /// <summary>32 bytes. Every kind but <see cref="PassPhraseType.UserId"/> gives the device's key.</summary>
    byte[] GetKey(PassPhraseType passPhraseType);
}

public sealed class DataProtectionProvider(IDataFormatHolder dataFormatHolder, DeviceId deviceId, UserIdentity identity)
    : IDataProtectionProvider
{
    // Every save ever written depends on these bytes.
    internal static readonly byte[] SALT = "5d1c0e7ab94f2386"u8.ToArray();

    private readonly byte[] _deviceUidKey = GenerateKey(deviceId.GetId());
    private byte[]? _userUidKey;

    public byte[] GetSalt() => SALT;

    public PassPhraseType GetPassPhraseType(Type type) =>
        dataFormatHolder.GetDataFormatInfo(type).formatType == DataFormatType.ProtectedWithUserId && identity.IsKnown
            ? PassPhraseType.UserId
            : PassPhraseType.DeviceId;

    public byte[] GetKey(PassPhraseType passPhraseType)
    {
        if (passPhraseType != PassPhraseType.UserId)
        {
            return _deviceUidKey;
        }

        return _userUidKey ??= identity.IsKnown
            ? GenerateKey(identity.UserId)
            : throw new ArgumentException("This save belongs to a user id that isn't known", nameof(passPhraseType));
    }

    internal static byte[] GenerateKey(string passPhrase) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(passPhrase), SALT, 1000, HashAlgorithmName.SHA1, 32);
}
