import { answer } from '../../../core/questions';
import { guildServices } from '../../../social/guild/services';
import '../icons';
import { GuildBattleItem } from './guild-battle-item';

answer(guildServices, {
  duelPanel(activity) {
    const panel = new GuildBattleItem();
    panel.setData(activity);
    return panel;
  },
});
