namespace Realm.SchemaGen;

/// <summary>Turns the message schemas into C#.</summary>
static class ProtocolGenerator
{
    public static int Run(string schemas, string output) => throw new NotImplementedException();
}
