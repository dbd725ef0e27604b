/*
 * Adds the start of the red-dot manager and two checks when it is imported. The checks have to be
 * registered before `INIT_MANAGER`, since the manager reads their triggers only once, as it
 * starts.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { startup } from '../../core/start/main-manager';
import { uiServices } from '../services';
import { redDots } from './red-dots';
import { RedPointId } from './red-point-id';
import { RedPointManager } from './red-point-manager';

startup.add('RedPointManager', { on: 'INIT_MANAGER', step: 4, start: () => RedPointManager.getInstance() });

/** Lit while the preview of coming features has a reward to claim. */
redDots.add('checkGongnengPreRed', {
  ids: [RedPointId.gongnengPre_red],
  on: [1051, 1053],
  // The manager's own listeners for both messages set this flag before the check runs.
  check: () => GlobalData.playerData.gongnengPreRed,
});

redDots.add('checkNewCustomerServiceMsg', {
  ids: [RedPointId.new_customer_service_msg],
  on: [EventType.SDK_NEW_CUSTOMER_SERVICE_MSG],
  check: () => (uiServices.host().newCSMsgNum ?? 0) > 0,
});
