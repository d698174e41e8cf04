namespace Realm.Game.Common.Consts;

/// <summary>Numbers by name, which scripts may put in.</summary>
public sealed class ConfigConst : Singleton<ConfigConst>
{
    public readonly Dictionary<string, string> configDatas = [];

    /// <summary>0 for what is no number.</summary>
    public int GetConfigData(string name) => int.TryParse(Find(name), out int value) ? value : 0;

    /// <summary>Reads "[1,2,3]".</summary>
    public List<int> GetConfigDatas(string name) => Find(name) is { } text ? [.. text[1..^1].Split(',').Select(int.Parse)] : [];

    string? Find(string name)
    {
        if (!configDatas.TryGetValue(name, out string? text)) NetLog.error(this, "配置项不存在:" + name);
        return text;
    }
}
