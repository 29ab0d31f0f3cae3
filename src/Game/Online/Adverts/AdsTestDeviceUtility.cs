using System.Security.Cryptography;
using System.Text;

namespace Quendal.Online;

/// <summary>Names this machine to the consent service while its forms are tried out. The plain name goes nowhere, not even into the log.</summary>
internal static class AdsTestDeviceUtility
{
    public static string GetTestDeviceId() => CalculateMD5Hash(Environment.MachineName).ToUpperInvariant();

    /// <summary>Every character beyond ASCII becomes "?".</summary>
    public static byte[] GetASCIIBytes(string text) => Encoding.ASCII.GetBytes(text);

    public static string CalculateMD5Hash(string text) => Convert.ToHexStringLower(MD5.HashData(GetASCIIBytes(text)));
}
