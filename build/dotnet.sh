# Sourced by ./play, ./test and build/setup.sh: an SDK in the home folder counts, whoever has put it there, unless it is half unpacked.
unpacking="$HOME/.dotnet/unpacking"
has_dotnet() { [ ! -e "$unpacking" ] && command -v dotnet >/dev/null; }
has_sdk() { has_dotnet && dotnet --list-sdks | grep -q '^10\.'; }
if [ ! -e "$unpacking" ] && [ -x "$HOME/.dotnet/dotnet" ] && compgen -G "$HOME/.dotnet/sdk/10.*" >/dev/null; then
    export DOTNET_ROOT="$HOME/.dotnet" PATH="$HOME/.dotnet:$PATH"
fi

# Runs what it is given when no other call installs or builds in this folder: they would write to the same files.
alone() {
    local lock="${BASH_SOURCE[0]%/*}/../src/Velmora.Desktop/obj/building"
    if ! { mkdir -p "${lock%/*}" && touch "$lock"; } 2>/dev/null; then # also after a start with sudo
        echo "The game must be built anew, and you may not write in its folder: take a copy, or make all of it yours." >&2
        exit 1
    fi
    exec 9> "$lock"
    while command -v flock >/dev/null && ! flock -n 9; do
        echo "Waiting for another call that builds the game" >&2
        sleep 5
    done
    "$@" 9>&- # servers of a build outlive it
    exec 9>&-
}
