/*
 * Connects the network code to the rest of the program when it is imported: start steps, the
 * silence notice, the handler for refusals, the message sender for the interface and a state
 * entry. It mostly hands over functions, which run later.
 */
import { provideServices } from '../core/declare-services';
import { mainScene } from '../core/start/main';
import { startup } from '../core/start/main-manager';
import { gameState } from '../engine/game-state';
import { uiServices } from '../ui/services';
import { Inquirer } from './inquiries';
import { MsgId } from './message-proto';
import { messages } from './messages';
import { NetClient } from './net-client';
import { ReLoginManager } from './re-login-manager';
import { showRefusal } from './refusals';
import { ServerSilenceNotice } from './silence';

// Eager, so each register module runs on import; a new one is picked up by its file name alone.
import.meta.glob('./**/register.ts', { eager: true });

startup.add('ReLoginManager', { on: 'INIT_MANAGER', step: 33, start: () => ReLoginManager.getInstance() });
// Starts after the managers that store the answers.
startup.add('Inquirer', { on: 'MAINUI_INIT_FINISH', step: 50, start: () => Inquirer.getInstance() });
mainScene.add('Silence', { layer: 'ToastLayer', create: () => new ServerSilenceNotice() });
messages.add(MsgId.S2C_20, 'refusal', ({ code, pars }) => showRefusal(code, pars));
// `ui` can't import this module, and knows messages only by their numbers.
provideServices(uiServices, { sendMsg: NetClient.sendMsg as typeof uiServices.sendMsg });
// A function, so the values are read when asked for and not frozen at registration.
gameState.set('net', () => ({ open: NetClient.isOpen, kuaFu: NetClient.isKuaFu(), last: NetClient.lastMessages }));
