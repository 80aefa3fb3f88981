# Sourced by ./play, ./test and build/pack: what the program needs from the machine.
# On Debian and its relatives missing packages are installed, elsewhere they are named.
root=$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")/..
source "$root/build/dotnet.sh"

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# Says what is being done, passes on what comes of it, and says it again after each pause: nobody shall think that it hangs.
tell() {
    local line since
    echo "$1"
    while since=$SECONDS; do
        if IFS= read -r -t 8 line; then
            echo "$line"
        elif [ $((SECONDS - since)) -gt 6 ]; then # in older shells a pause and the end have the same code
            echo "$line  ... $1"
        else
            printf %s "$line"
            break
        fi
    done
} >&2

# What a compiler was writing when a build broke off would count as whole from then on.
archive=
trap 'rm -f "$archive"; find "$root"/{src,tests}/*/obj/*/ -type f -mmin -1 -delete 2>/dev/null || true; exit 130' HUP INT TERM

packages=(libssl3 fonts-noto-core fonts-noto-cjk libfontconfig1 libgl1 libgl1-mesa-dri libegl1
          libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxfixes3 libxss1 libxkbcommon0 libasound2)

installed() { dpkg-query -W -f '${db:Status-Abbrev}\n' "$1" 2>/dev/null | grep -q '^ii'; }
as_root() {
    set -- env LC_ALL=C DEBIAN_FRONTEND=noninteractive "$@"
    if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi
}
apt() { as_root apt-get "$@" 3>&2 2>&1 >&3; } # gives back what it complains about

# Many systems have no package of it: then its makers' archive goes into the home folder, after its sum has been checked.
fetch_sdk() {
    local machine sum
    case "$(uname -sm)" in
        "Linux x86_64") machine=x64 sum=577d0eb17fec33d029104c5c63a1ab0accc3e28776274abef2218dbac5af18d2109b5406d26b31d76f5c245215e3ba0926a94c20246c672c41847c9e1eb1dc50 ;;
        "Linux aarch64") machine=arm64 sum=3533a3869da219cac45c567aadac3d8e96cdf1c6a04fe1c1d5fdeefea5d45af8424488f0144730d11b4a751f7ad546fb11e4c2b2725cd8401efee726711f8f11 ;;
        *) return 1 ;;
    esac
    local from=${VELMORA_SDK_URL:-https://builds.dotnet.microsoft.com/dotnet/Sdk/10.0.404/dotnet-sdk-10.0.404-linux-$machine.tar.gz}
    sum=${VELMORA_SDK_SHA512:-$sum}
    archive=$(mktemp)
    echo "Fetching the .NET SDK 10 (240 MB)" >&2
    if ! if command -v curl >/dev/null; then curl -fL# -o "$archive" "$from"; else wget -O "$archive" "$from"; fi; then
        rm -f "$archive"
        echo "It could not be fetched from $from" >&2
        return 1
    fi
    if ! echo "$sum  $archive" | sha512sum --check --status; then
        rm -f "$archive"
        echo "What came from $from is not the SDK that was expected; nothing of it was unpacked." >&2
        return 1
    fi
    if ! { mkdir -p "$HOME/.dotnet" && touch "$unpacking" && tar -xzf "$archive" -C "$HOME/.dotnet" \
        && sync -f "$unpacking"; } 2>/dev/null | tell "Unpacking it"; then # else a power cut leaves empty files without the mark
        rm -f "$archive"
        echo "The SDK could not be unpacked into $HOME/.dotnet: is there room for 700 MB?" >&2
        exit 1
    fi
    rm -f "$archive" "$unpacking"
    source "$root/build/dotnet.sh"
    has_sdk
}

# A disk that fills up half-way would end the first build in a page of errors. What an earlier call has loaded counts.
if [ ! -e "$root/src/Velmora.Desktop/obj/project.assets.json" ]; then
    need=3400
    if command -v apt-get >/dev/null && ! installed fonts-noto-cjk; then need=4000; fi # packages often go to the same disk
    case "$0" in *test) need=$((need + 500)) ;; esac
    room=$(df -Pm "$HOME" | awk 'NR == 2 { print $4 }')
    loaded=$(du -smc "$HOME"/{.dotnet,.nuget,.local/share/NuGet} 2>/dev/null | awk 'END { print $1 }') || true # some of them may be missing
    if [ $((room + loaded)) -lt $need ]; then
        echo "There is too little room in $HOME: $((need - loaded)) MB are needed, and $room MB are free." >&2
        exit 1
    fi
    echo "The first call loads up to 800 MB, which takes a few minutes." >&2
fi

if command -v apt-get >/dev/null; then
    missing=()
    for package in "${packages[@]}"; do
        installed "$package" || installed "${package}t64" || missing+=("$package")
    done
    dpkg-query -W -f '${Package}\n' 'libicu*' 2>/dev/null | grep -qE '^libicu[0-9]+$' || missing+=('^libicu[0-9]+$')
    if ! has_sdk; then
        if apt-cache show dotnet-sdk-10.0 >/dev/null 2>&1; then
            missing+=(dotnet-sdk-10.0)
        elif ! command -v curl >/dev/null && ! command -v wget >/dev/null; then
            missing+=(curl ca-certificates)
        fi
    fi

    if [ ${#missing[@]} -gt 0 ]; then
        if [ "$(id -u)" != 0 ] && ! command -v sudo >/dev/null; then
            echo "Please install as root: apt-get install ${missing[*]}" >&2
            exit 1
        fi
        echo "Installing: ${missing[*]}" >&2
        # Another apt may be at work. Nobody else would wait for the lock of the lists.
        until trouble=$(apt update); do
            case "$trouble" in
                *"get lock"*) echo "Waiting for another apt" >&2; sleep 5 ;;
                *"E: "*) echo "$trouble" >&2; break ;; # many systems have a source that is dead: the install tells whether it is needed
                *) echo "$trouble" >&2; exit 1 ;; # apt never ran
            esac
        done
        # libasound2 is a virtual name on newer releases.
        apt-cache show libasound2t64 >/dev/null 2>&1 && missing=("${missing[@]/%libasound2/libasound2t64}")
        as_root dpkg --configure -a >&2 2>/dev/null || true # apt asks for it where an earlier call was broken off
        trouble=$(apt -o DPkg::Lock::Timeout=300 install -y --no-install-recommends "${missing[@]}") || { echo "$trouble" >&2; exit 1; }
        case "$trouble" in *interrupted*) exit 130 ;; esac # after Ctrl-C it finishes its work, and calls that done
    fi
elif [ "$(uname)" = Linux ] && ! fc-list 2>/dev/null | grep -q 'Noto Sans CJK'; then
    echo "The Noto fonts seem to be missing (Noto Sans and Noto Sans CJK): some languages may show boxes." >&2
fi

if ! has_sdk && ! fetch_sdk; then
    echo "The .NET SDK 10 is missing: take it from the .NET download page, or unpack its archive into an empty $HOME/.dotnet." >&2
    exit 1
fi
