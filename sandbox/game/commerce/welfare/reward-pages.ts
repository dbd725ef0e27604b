import { HuoDongType } from '../../../../src/core/constants/codes.ts';
import { Registry } from '../../../../src/core/registry.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { functions } from '../../../tables/unlocking.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';

/** Pages with rewards, by the position of each page in the list of states. */
export const Welfare = {
  PREMIUM: HuoDongType.ZUNXIANG,
  PACKS: HuoDongType.LIBAO,
  SIGN: HuoDongType.QIANDAO,
  FILMS: HuoDongType.AD,
  FUNDS: HuoDongType.GROWUP_JIJIN,
} as const;

interface RewardPage {
  /** Id of the feature that has to be unlocked. */
  system: string;
  /** Whether the player can claim something on the page. */
  waits: (role: Role) => boolean;
}
/** Pages with rewards, whose red dot is on while something can be claimed. */
export const rewardPages = new Registry<number, RewardPage>();

/** Milliseconds between two checks. */
const CHECK_INTERVAL_MS = 300;

const levelOf = (system: string): number => functions.find(({ id }) => id === system)!.openPars[0]!;

/** States that the player was last sent, and the time of the next check. */
const lastSentTo = oneForEach((_role: Role) => ({ text: '', next: 0 }));

function sendStates(role: Role, always = false): void {
  const told = lastSentTo(role);
  const states = [...role.activityStatus];
  for (const [type, { system, waits }] of rewardPages.entries())
    states[type] = role.record.lv >= levelOf(system) && waits(role) ? '1' : '0';
  const text = rewardPages
    .entries()
    .map(([type]) => states[type])
    .join('');
  if (text === told.text && !always) return;
  told.text = text;
  role.player?.push(MsgId.S2C_531, { strs: states });
}

characterEvents.becomesReady.add('welfare', (role) => sendStates(role, true));
characterEvents.ticks.add('welfare', (role) => {
  const told = lastSentTo(role);
  if (!role.player?.showsCharacter || Date.now() < told.next) return;
  told.next = Date.now() + CHECK_INTERVAL_MS;
  sendStates(role);
});
