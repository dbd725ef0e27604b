/*
 * Supplies the guild services with two duel components: a new GuildBattleItem filled with the
 * given activity, and a DateStrip for the given dates.
 */
import { provideServices } from '../../../core/declare-services';
import { make } from '../../../engine/make';
import { guildServices } from '../../../social/guild/services';
import '../icons';
import { DateStrip } from './date-strip';
import { GuildBattleItem } from './guild-battle-item';

provideServices(guildServices, {
  duelPanel(activity) {
    const panel = new GuildBattleItem();
    panel.setData(activity);
    return panel;
  },
  duelDays: (dates) => make(DateStrip, { dates }),
});
