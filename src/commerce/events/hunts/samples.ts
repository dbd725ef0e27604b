import { samples } from '../../../ui/dialogs/samples';
import { sampleItems } from '../../../ui/rewards/samples';
import { tabOf } from '../feast';
import { feasts } from '../feasts';

const sampleBoxes = (baoXiangCount: number, baoXiangQuality: number) => ({
  baoXiangCount,
  baoXiangQuality,
  xunBaoDouble: 2,
  items: sampleItems(baoXiangCount),
});

for (const feast of feasts) {
  const [hunt, belt] = [tabOf(feast, 'boxes'), tabOf(feast, 'belt')];
  if (hunt) for (const name of [hunt.stage, hunt.won]) samples.add(name, () => [sampleBoxes(3, 5), sampleBoxes(10, 2)]);
  if (belt) samples.add(belt.won, () => [{ items: sampleItems(1) }, { items: sampleItems(10) }]);
}
