import { WaiGuanType } from '../../../../src/growth/looks/look-rules.ts';
import { legends } from '../../../tables/legends.ts';
import { appearances, lookId } from '../../../tables/looks.ts';
import { mounts } from '../../../tables/mounts.ts';
import { looksOf } from '../../growth/looks.ts';
import { giveMount } from '../../growth/mounts.ts';
import { sold } from './orders.ts';
import { purchaseOwners } from './sales.ts';

// Outfits belong to a single character, so packs are counted for each character. Mounts are shared by the account.
for (const { giftId } of legends) purchaseOwners.set(`${giftId}`, (role) => role);

/** Gives the outfit with all stars, or the mount, for which a legendary pack was bought. */
sold.add('legends', (role, { pack }) => {
  const legend = legends.find(({ giftId }) => `${giftId}` === pack?.id);
  const [id = '', stars] = legend?.piFuId.split('_') ?? [];
  const kind = appearances.get(lookId(WaiGuanType.Skin, id))?.kind;
  const outfit = kind && looksOf(role).ofKind(WaiGuanType.Skin, kind);
  if (outfit) looksOf(role).addLook(outfit, Number(stars));
  const mount = [...mounts.values()].find(({ giftId }) => giftId && `${giftId}` === pack?.id);
  if (mount) giveMount(role, mount.id);
});
