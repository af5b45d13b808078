// Starts the game; what Run returns becomes the exit code.
return Ravok.Desktop.DesktopGame.Run(args);
