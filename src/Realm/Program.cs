/*
 * Sets the invariant culture and SteadyOutput before the command line runs.
 */
using System.Globalization;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Realm.SteadyOutput.Install();

return Realm.CommandLine.Run(args);
