/*
 * Puts RangeDownload's questions to a single WebRequest, made in the constructor and released by
 * Close.
 */
namespace Realm.Game.Resources.Update;

/// <summary>A download by the system's own web client.</summary>
public sealed class DownloadHelp1 : RangeDownload
{
    readonly WebRequest request;
    readonly long held;

    public DownloadHelp1(string strUrl, string strFileName) : base(strUrl, strFileName)
    {
        // Measured before the request is made, as the transfer may lengthen the file; Download
        // subtracts it to tell new bytes from old.
        held = GetFileLeng(strFileName);
        request = WebRequest.Download(strUrl, strFileName);
    }

    public override bool IsDone => request.Done && request.Error == null;
    public override int Leng { get; set; }
    /// <summary>
    /// Does not fall back while the request has counted less than was there: 2048 held and 0
    /// received give 2.
    /// </summary>
    public override int Position => (int)((float)Math.Max(held, request.BytesReceived) / Kilo);
    public override bool DiskFull => request.DiskFull;
    public override bool Progressed => Download > 0;

    /// <summary>Bytes of this transfer alone.</summary>
    public long Download => Math.Max(0, request.BytesReceived - held);

    public override string Err => request.Done && request.Error is { } error ? error : "";
    public override void Close() => request.Dispose();
}
