using Ravok.Drive;

return args switch
{
    ["--player", var commands, var answers, var lead, .. var game] => Player.Run(commands, answers, new(long.Parse(lead)), game),
    ["--windows-not-shown"] => ShownWindows.TellMissing(),
    _ => new Director(args).Run(),
};
