import { installSpy } from '../engine/spy';
import { isNativeBuild } from '../login/hosts/hosts';
import { imitateHost } from '../login/hosts/imitations';
import { startProgram } from '../login/hot-update/installed-program';

/** What only developers see: the game's inside for tests, and other hosts. */
export async function prepare(): Promise<void> {
  installSpy();
  imitateHost(new URLSearchParams(location.search));
  if (isNativeBuild()) await startProgram();
}
