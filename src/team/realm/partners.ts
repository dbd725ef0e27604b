/*
 * Builds the object through which a partner picker lists, adds, removes and re-equips partners for
 * one floor. Mode and map id are read once, when partnersFor is called, while the team is a
 * function and is read anew for each offer. HuanjingManager.cacheHuobanState, shared by all
 * callers, records by id who is in the team.
 */
import { type PartnerSource, partnersOf } from '../../dungeon/partner';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import { type HuanJingModel, HuanjingManager } from './huanjing-manager';

/** Partners for a floor of the illusion realm. They use the skill sets that were chosen for raids. */
export function partnersFor(
  { type, nextTempData: { mapId } }: HuanJingModel,
  team: () => readonly string[],
): PartnerSource {
  const { cacheHuobanState } = HuanjingManager;
  return {
    ask(hear) {
      // The cache is rebuilt before hear runs, so the listener already finds the membership of
      // every partner it receives.
      const take = (partners: Parameters<typeof hear>[0]) => {
        cacheHuobanState.clear();
        for (const { id } of partners) cacheHuobanState.set(id, team().includes(id));
        hear(partners);
      };
      sendRequest(
        unboundSender,
        MsgId.C2S_945,
        { str: mapId },
        (offer) => take(partnersOf(offer)),
        () => hear([]),
      );
    },
    add(button, partner, done) {
      const choice = { strValue: partner.id, intValue: this.skillSetOf(partner), intValue2: type, strValue2: mapId };
      sendRequest(button, MsgId.C2S_946, choice, () => {
        cacheHuobanState.set(partner.id, true);
        done();
      });
    },
    remove(button, { id }) {
      sendRequest(button, MsgId.C2S_947, { strValue: id, intValue: type }, () => cacheHuobanState.set(id, false));
    },
    // For a partner in the team, the index is stored in the answer callback of the request;
    // otherwise it is stored at once and add sends it later through skillSetOf.
    changeSkillSet(button, { id }, set, isIn, done) {
      const keep = () => {
        TeamFubenManager.setPartnerProgramIndex(id, set);
        done();
      };
      if (isIn) sendRequest(button, MsgId.C2S_948, { strValue: id, intValue: type, intValue2: set }, keep);
      else keep();
    },
    skillSetOf: ({ id }) => TeamFubenManager.getPartnerProgramIndex(id),
  };
}
