import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const LOCK_FILE = 'package-lock.json';
/** File that npm writes as the last step of every installation. */
const INSTALLED_LOCK_FILE = 'node_modules/.package-lock.json';

/** Installs the npm packages, unless the versions in the lock file are installed already. */
export function installPackages() {
  if (isInstalled()) return;
  console.log('Installing packages …');
  const command = 'npm ci --include=dev --prefer-offline --no-audit --no-fund --loglevel=error';
  const { status } = spawnSync(command, { shell: true, stdio: 'inherit' });
  // npm has printed the reason.
  if (status !== 0) process.exit(1);
}

function isInstalled() {
  if (!existsSync(INSTALLED_LOCK_FILE)) return false;
  const installed = packagesIn(INSTALLED_LOCK_FILE);
  return Object.entries(packagesIn(LOCK_FILE)).every(
    // Optional packages are mostly builds for other systems, so they may be missing.
    ([path, { version, optional }]) =>
      path === '' || installed[path]?.version === version || (optional && !installed[path]),
  );
}

const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
