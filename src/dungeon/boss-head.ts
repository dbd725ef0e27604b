import { DownLoadManager } from '../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../core/content/down-load-utils';
import { make } from '../engine/make';
import { Portrait } from '../ui/kit/portrait';
import { creatureTable } from '../world/things/tables';

const pictureOf = (name: string): string =>
  name && DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(name, '.png', IMG_URL_TYPE.MONSTER_HEAD));

/** The head of a boss. Pale: he has fallen. */
export function makeBossHead(id: string, size: number, isDead = false): Portrait {
  const src = pictureOf(creatureTable.get(id)?.monsteHead ?? '');
  const portrait = make(Portrait, { size, color: isDead ? 'Ink' : 'Violet', src });
  portrait.node.alpha = isDead ? 0.6 : 1;
  return portrait;
}
