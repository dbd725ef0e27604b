/*
 * Adds a "market" command with which a game master fills, opens or empties the auction for tests.
 * The first word after the command picks the deed, and a number may follow. The market is brought
 * up to the present before the deed is done, and both use the same time.
 */
import { GOLD_TYPE } from '../../../../src/commerce/auction/money.ts';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { fitsVocation } from '../../../../src/items/model/wearing.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { gearKinds } from '../../../tables/gear-kinds.ts';
import type { Role } from '../../characters/role.ts';
import { pickRandom } from '../../items/random.ts';
import { svrTime } from '../../server/clock.ts';
import { simulatedPlayers } from '../../social/simulated-players.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { market } from './market.ts';
import { BARGAIN_PRICE, offerFrom } from './sellers.ts';

const MAX_OFFERS = 20_000;

function addBargain({ record: { vocation, lv } }: Role, now: number): void {
  const kind = pickRandom(gearKinds.filter((row) => fitsVocation({ row }, vocation)));
  // Characters below level 20 get a piece chosen as for level 20.
  const make = { set: ItemIndex.bodyEquip2, lv: gearLevelAt(Math.max(20, lv)), quality: GearQuality.EPIC, kind };
  const offer = offerFrom(pickRandom(simulatedPlayers()), now - HOUR, now, {
    make,
    wish: BARGAIN_PRICE,
    type: GOLD_TYPE,
  });
  // There may be no offer, and then nothing is added.
  if (offer) market.add(offer);
}

const marketCommands: Readonly<Record<string, (role: Role, now: number, count: number) => void>> = {
  fill: (_, now, count) => market.addOffersUntil(Math.min(count, MAX_OFFERS), now),
  open: (_, now) => market.openAll(now),
  sell: (role, now) => {
    for (const offer of market.offersOf(role)) market.sellNow(offer, now);
  },
  bargain: addBargain,
};

const desc = '"open" ends all publicity; "sell": what you offer; "bargain": one for you; "fill,10000": so many offers';
addWorldCommand('market', 'Auction', desc, ({ role }, [deed = '', count = 0]) => {
  const now = svrTime();
  market.live(now);
  // An unknown deed does nothing, and a count that isn't a number becomes 0. For "fill,50000" the
  // cap makes it 20,000.
  marketCommands[deed]?.(role, now, Number(count) || 0);
});
