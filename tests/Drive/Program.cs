/*
 * The first argument decides whether this process plays, tells of missing windows or directs.
 */
using Ravok.Drive;
using Ravok.Engine;

Terminal.Open();
return args switch
{
    ["--player", var commands, var answers, var now, .. var game] => Player.Run(commands, answers, new(long.Parse(now), DateTimeKind.Utc), game),
    ["--windows-not-shown"] => ShownWindows.TellMissing(),
    _ => new Director(args).Run(),
};
