import { answer } from '../../core/questions';
import { startup } from '../../core/start/main-manager';
import { hudServices } from '../../hud/services';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { TBActivityManager } from './tb-activity-manager';

const manager = () => TBActivityManager.getInstance();

startup.add('TBActivityManager', { on: 'MAINUI_INIT_FINISH', step: 13, start: () => manager().getMsgInfo() });

messages.add(MsgId.S2C_1216, 'TBActivityManager', (status) => manager().hearStatus(status));

answer(hudServices, { raidEventEnd: () => manager().activityEndTime, openRaid: () => manager().openRaid });
