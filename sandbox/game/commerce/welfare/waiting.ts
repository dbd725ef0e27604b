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

/** Whether something can be claimed there. */
export const waiting = new Registry<number, (role: Role) => boolean>();

/** Milliseconds between two looks. */
const PAUSE = 300;

const systems: Readonly<Record<number, string>> = {
  [Welfare.PREMIUM]: 'so_zunxiang',
  [Welfare.PACKS]: 'so_libao',
  [Welfare.SIGN]: 'so_qiandao',
  [Welfare.FILMS]: 'so_guanggao',
};
const opensAt = (type: number): number => {
  const system = systems[type] ?? 'so_jijin';
  return functions.find(({ id }) => id === system)?.openPars[0] ?? 0;
};
const levels = new Map<number, number>();

/** What somebody was told, and when to look again. */
const toldTo = oneForEach((_role: Role) => ({ text: '', next: 0 }));

function tell(role: Role, always = false): void {
  const told = toldTo(role);
  const states = [...role.activityStatus];
  for (const [type, waits] of waiting.entries()) {
    const from = levels.get(type) ?? opensAt(type);
    levels.set(type, from);
    states[type] = role.record.lv >= from && waits(role) ? '1' : '0';
  }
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
