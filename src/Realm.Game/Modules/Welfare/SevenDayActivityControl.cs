/*
 * Sends the message that Module_29 builds, with no arguments.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class SevenDayActivityControl : BaseControl<SevenDayActivityControl>
{
    public void Send_29_143() => Send(Module_29.write_29_143());
}
