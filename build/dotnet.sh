# Sourced by ./play and build/setup.sh: an SDK in the home folder counts, whoever has put it there, unless it is half unpacked.
unpacking="$HOME/.dotnet/unpacking"
has_dotnet() { [ ! -e "$unpacking" ] && command -v dotnet >/dev/null; }
has_sdk() { has_dotnet && dotnet --list-sdks | grep -q '^10\.'; }
if [ ! -e "$unpacking" ] && [ -x "$HOME/.dotnet/dotnet" ] && compgen -G "$HOME/.dotnet/sdk/10.*" >/dev/null; then
    export DOTNET_ROOT="$HOME/.dotnet" PATH="$HOME/.dotnet:$PATH"
fi
