import { WaiGuanType } from '../../../../src/growth/looks/look-rules.ts';
import { legends } from '../../../tables/legends.ts';
import { lookId, wardrobe } from '../../../tables/looks.ts';
import { mounts } from '../../../tables/mounts.ts';
import { looksOf } from '../../growth/looks.ts';
import { giveMount } from '../../growth/mounts.ts';
import { sold } from './orders.ts';
import { books } from './sales.ts';

// Each character has outfits of his own, while an account shares its mounts.
for (const { giftId } of legends) books.set(`${giftId}`, (role) => role);

/** What legendary packs are bought for: an outfit with all its stars, or a mount. */
sold.add('legends', (role, { pack }) => {
  const legend = legends.find(({ giftId }) => `${giftId}` === pack?.id);
  const [id = '', stars] = legend?.piFuId.split('_') ?? [];
  const kind = wardrobe.get(lookId(WaiGuanType.Skin, id))?.kind;
  const outfit = kind && looksOf(role).ofKind(WaiGuanType.Skin, kind);
  if (outfit) looksOf(role).gain(outfit, Number(stars));
  const mount = [...mounts.values()].find(({ giftId }) => giftId && `${giftId}` === pack?.id);
  if (mount) giveMount(role, mount.id);
});
