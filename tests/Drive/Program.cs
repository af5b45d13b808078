using Ravok.Drive;

return args is ["--player", var commands, var answers, .. var game] ? Player.Run(commands, answers, game) : new Director(args).Run();
