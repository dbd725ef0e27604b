import { HuoDongType } from '../../../../src/core/constants/codes.ts';
import { Registry } from '../../../../src/core/registry.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { functions } from '../../../tables/unlocking.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';

/** The pages on which something can wait, by their places in the list of their states. */
export const Welfare = {
  PREMIUM: HuoDongType.ZUNXIANG,
  PACKS: HuoDongType.LIBAO,
  SIGN: HuoDongType.QIANDAO,
  FILMS: HuoDongType.AD,
  FUNDS: HuoDongType.GROWUP_JIJIN,
} as const;

interface Page {
  /** The function that has to be unlocked. */
  system: string;
  /** Whether something can be claimed there. */
  waits: (role: Role) => boolean;
}
export const waiting = new Registry<number, Page>();

/** Milliseconds between two looks. */
const PAUSE = 300;

const levelOf = (system: string): number => functions.find(({ id }) => id === system)!.openPars[0]!;

/** What somebody was told, and when to look again. */
const toldTo = oneForEach((_role: Role) => ({ text: '', next: 0 }));

function tell(role: Role, always = false): void {
  const told = toldTo(role);
  const states = [...role.activityStatus];
  for (const [type, { system, waits }] of waiting.entries())
    states[type] = role.record.lv >= levelOf(system) && waits(role) ? '1' : '0';
  const text = waiting
    .entries()
    .map(([type]) => states[type])
    .join('');
  if (text === told.text && !always) return;
  told.text = text;
  role.player?.push(MsgId.S2C_531, { strs: states });
}

moments.isReady.add('welfare', (role) => tell(role, true));
moments.lives.add('welfare', (role) => {
  const told = toldTo(role);
  if (!role.player?.canSee || Date.now() < told.next) return;
  told.next = Date.now() + PAUSE;
  tell(role);
});
