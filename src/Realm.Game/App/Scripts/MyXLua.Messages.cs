using Realm.Engine.Scripts;

namespace Realm.Game.App.Scripts;

// Messages that only the scripts know.
public static partial class MyXLua
{
    /// <summary>
    /// The scripts' own messages: by module, then by command ("150_3"), the fields that are sent and those that are received;
    /// and the fields of the records in them.
    /// </summary>
    public static void GetLuaProtoDescribe(out Dictionary<int, Dictionary<string, List<List<string>>>>? mod, out Dictionary<string, List<string>>? pType)
    {
        (mod, pType) = (null, null);
        if (Function("GetProtoDescribe") is not { } describe) return;
        var answers = describe.Run();
        mod = describe.Take<Dictionary<int, Dictionary<string, List<List<string>>>>?>(answers, 0);
        pType = describe.Take<Dictionary<string, List<string>>?>(answers, 1);
    }

    public static void HandleProptoMsg(string cmd, ScriptTable msg) => Function("HandleProptoMsg")?.Run(cmd, msg);

    public static void SendMessage(string cmd, object? obj) => BaseLuaControl.Instance.SendMessage(cmd, obj);

    /// <summary>Reads a field that the class does not declare, for scripts that replace its <c>read</c>.</summary>
    public static void ReadForProto(BaseProto proto, ByteStream msData, string name, string typeStr) =>
        proto.SetExData(name, DataUtil.ReadObject(DataUtil.GetDataType(typeStr), msData));

    /// <summary>Reads some fields of a record that the scripts describe; -1 stands for its end.</summary>
    public static void ReadForPType(BaseProto proto, ByteStream msData, string typeStr, int fromIndex, int end)
    {
        var fields = DataUtil.GetPTypeDesc(typeStr);
        for (int i = fromIndex; i < (end == -1 ? fields.Length : end); i++)
            proto.SetExData(fields[i].name, DataUtil.ReadObject(fields[i].type, msData));
    }
}
