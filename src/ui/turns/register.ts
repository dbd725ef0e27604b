/*
 * Adds the question row to the main screen, in dungeons too, and has the turns start with the
 * managers.
 */
import { startup } from '../../core/start/main-manager';
import { mainParts } from '../main-screen/main-parts';
import { QuestionRow } from './question-row';
import { Turns } from './turns';

mainParts.add('QuestionRow', { area: 'offer', order: 20, create: () => new QuestionRow(), inDungeons: true });
startup.add('Turns', { on: 'INIT_MANAGER', step: 1, start: () => Turns.getInstance() });
