namespace Realm.Game.Modules.HangUp;

/// <summary>For a button that pays and stays where it is: the second half of a double click does not count.</summary>
sealed class SingleClicks
{
    const double Rest = 0.6;

    double next;

    public bool Allow()
    {
        if (Platform.Clocks.Real < next) return false;
        next = Platform.Clocks.Real + Rest;
        return true;
    }
}
