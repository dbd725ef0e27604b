import { installSpy } from '../engine/spy';
import { isNativeBuild } from '../login/hosts/hosts';
import { imitateHost } from '../login/hosts/imitations';
import { startProgram } from '../login/hot-update/installed-program';
import { tools } from './tools';
import { walkIn } from './walk-in';

/** What only developers see: the game's inside for tests, other hosts, and a short way to what they build. */
export async function prepare(): Promise<void> {
  const address = new URLSearchParams(location.search);
  installSpy(tools);
  imitateHost(address);
  walkIn(address);
  if (isNativeBuild()) await startProgram();
}
