import { installSpy } from '../engine/spy';
import { imitateHost } from '../login/hosts/imitations';

/** What only developers see: the game's inside for tests, and other hosts. */
export function prepare(): void {
  installSpy();
  imitateHost(new URLSearchParams(location.search));
}
