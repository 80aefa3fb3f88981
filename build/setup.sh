# Sourced by ./play and ./test: what the program needs from the machine.
# On Debian and its relatives missing packages are installed, elsewhere they are named.

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

packages=(fonts-noto-core fonts-noto-cjk libfontconfig1 libgl1 libgl1-mesa-dri libegl1
          libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxfixes3 libxss1 libxkbcommon0 libasound2)
sdk_hint=".NET SDK 10 is missing: install the package dotnet-sdk-10.0 (Debian 12 has none of its own) or take the SDK from the .NET download page."

installed() { dpkg-query -W -f '${db:Status-Abbrev}\n' "$1" 2>/dev/null | grep -q '^ii'; }
as_root() { if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi; }
has_sdk() { command -v dotnet >/dev/null && dotnet --list-sdks | grep -q '^10\.'; }

if command -v apt-get >/dev/null; then
    missing=()
    for package in "${packages[@]}"; do
        installed "$package" || installed "${package}t64" || missing+=("$package")
    done
    dpkg-query -W -f '${Package}\n' 'libicu*' 2>/dev/null | grep -qE '^libicu[0-9]+$' || missing+=('^libicu[0-9]+$')
    has_sdk || missing+=(dotnet-sdk-10.0)

    if [ ${#missing[@]} -gt 0 ]; then
        if [ "$(id -u)" != 0 ] && ! command -v sudo >/dev/null; then
            echo "Please install: ${missing[*]}" >&2
            exit 1
        fi
        echo "Installing: ${missing[*]}" >&2
        as_root apt-get update -qq >&2
        if ! has_sdk && ! apt-cache show dotnet-sdk-10.0 >/dev/null 2>&1; then
            echo "$sdk_hint" >&2
            exit 1
        fi
        # libasound2 is a virtual name on newer releases.
        apt-cache show libasound2t64 >/dev/null 2>&1 && missing=("${missing[@]/%libasound2/libasound2t64}")
        as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >&2 || exit 1
    fi
elif ! has_sdk; then
    echo "$sdk_hint" >&2
    exit 1
elif [ "$(uname)" = Linux ] && ! fc-list 2>/dev/null | grep -q 'Noto Sans CJK'; then
    echo "The Noto fonts seem to be missing (Noto Sans and Noto Sans CJK): some languages may show boxes." >&2
fi
