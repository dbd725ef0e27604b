import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { make } from '../../engine/make';
import { Portrait } from '../../ui/kit/portrait';
import type { YongbingRow } from './tables';

/** Whoever waits at the end of a raid. Pale: nobody goes there yet. */
export function makeRaidHead(row: YongbingRow | undefined, size: number, isPale = false): Portrait {
  const path = DownLoadUtils.getImgUrl(row?.subPic ?? '', '.png', IMG_URL_TYPE.MONSTER_HEAD);
  const portrait = make(Portrait, {
    size,
    color: isPale ? 'Ink' : 'Violet',
    src: row && DownLoadManager.getRemoteUrl(path),
  });
  portrait.node.alpha = isPale ? 0.6 : 1;
  return portrait;
}
