import { exec } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { promisify } from 'node:util';

/**
 * Names of the executables, the preferred ones first. The headless shell has no windows and needs less work for each
 * page.
 */
const EXECUTABLES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];
const APT_INSTALL = 'apt-get -qq install --yes --no-install-recommends';
const INSTALL_CHROMIUM = `apt-get -qq update && (${APT_INSTALL} chromium-headless-shell || ${APT_INSTALL} chromium)`;

/**
 * Stores the path of Chromium in the environment variable CHROMIUM. Installs Chromium first if it is missing, where
 * possible.
 */
export async function provideChromium() {
  const named = process.env.CHROMIUM;
  if (named && !existsSync(named)) throw new Error(`The variable CHROMIUM names ${named}, which isn't there.`);
  process.env.CHROMIUM = named || (findChromium() ?? (await installChromium()));
}

function findChromium() {
  const folders = process.env.PATH.split(delimiter);
  return folders.flatMap((folder) => EXECUTABLES.map((name) => join(folder, name))).find((file) => existsSync(file));
}

async function installChromium() {
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …');
    await promisify(exec)(INSTALL_CHROMIUM, { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } });
  }
  const chromium = findChromium();
  if (!chromium) throw new Error('Please install Chromium or Chrome, or name its path in the variable CHROMIUM.');
  return chromium;
}
