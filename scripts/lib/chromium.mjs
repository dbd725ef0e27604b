import { exec } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { promisify } from 'node:util';

/** The first has no windows, and needs less work for each page. */
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];
const INSTALL = 'apt-get -qq install --yes --no-install-recommends';
const APT = `apt-get -qq update && (${INSTALL} chromium-headless-shell || ${INSTALL} chromium)`;

/** Leaves the path of Chromium in the environment as CHROMIUM, and installs it first where it can. */
export async function provideChromium() {
  const named = process.env.CHROMIUM;
  if (named && !existsSync(named)) throw new Error(`The variable CHROMIUM names ${named}, which isn't there.`);
  process.env.CHROMIUM = named || (find() ?? (await install()));
}

function find() {
  const folders = process.env.PATH.split(delimiter);
  return folders.flatMap((folder) => NAMES.map((name) => join(folder, name))).find((file) => existsSync(file));
}

async function install() {
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …');
    await promisify(exec)(APT, { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } });
  }
  const chromium = find();
  if (!chromium) throw new Error('Please install Chromium or Chrome, or name its path in the variable CHROMIUM.');
  return chromium;
}
