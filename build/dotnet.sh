# Sourced by ./play and build/setup.sh: an SDK in the home folder counts, whoever has put it there.
has_sdk() { command -v dotnet >/dev/null && dotnet --list-sdks | grep -q '^10\.'; }
if [ -x "$HOME/.dotnet/dotnet" ] && compgen -G "$HOME/.dotnet/sdk/10.*" >/dev/null; then
    export DOTNET_ROOT="$HOME/.dotnet" PATH="$HOME/.dotnet:$PATH"
fi
