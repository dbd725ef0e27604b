import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const LOCK = 'package-lock.json';
/** npm writes it as the last step of every install. */
const INSTALLED = 'node_modules/.package-lock.json';

/** Installs the npm packages unless the ones that the lock file names are there. */
export function installPackages() {
  if (isInstalled()) return;
  console.log('Installing packages …');
  const command = 'npm ci --include=dev --prefer-offline --no-audit --no-fund --loglevel=error';
  const { status } = spawnSync(command, { shell: true, stdio: 'inherit' });
  // npm has said why.
  if (status !== 0) process.exit(1);
}

function isInstalled() {
  if (!existsSync(INSTALLED)) return false;
  const installed = packagesIn(INSTALLED);
  return Object.entries(packagesIn(LOCK)).every(
    // The optional ones are mostly builds for other systems.
    ([path, { version, optional }]) =>
      path === '' || installed[path]?.version === version || (optional && !installed[path]),
  );
}

const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
