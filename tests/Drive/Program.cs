using Ravok.Drive;

return args is ["--player", var commands, var answers, var lead, .. var game]
    ? Player.Run(commands, answers, new(long.Parse(lead)), game)
    : new Director(args).Run();
