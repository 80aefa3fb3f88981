# Sourced by ./play and build/setup.sh, which may have put an SDK into the home folder.
has_sdk() { command -v dotnet >/dev/null && dotnet --list-sdks | grep -q '^10\.'; }
if [ -e "$HOME/.dotnet/velmora" ]; then
    export DOTNET_ROOT="$HOME/.dotnet" PATH="$HOME/.dotnet:$PATH"
fi
