import { SingletonManager } from '../../../core/start/singleton';
import { gameState } from '../../../engine/game-state';
import { allDotsOf } from '../feast';
import { ListsView } from '../lists/lists-view';
import { addKind } from '../tab-kinds';
import { GoalStepsView } from './ladder-view';
import { GameTabState, GoalsState } from './states';
import { XunHuanManager } from './xun-huan-manager';

addKind('goals', {
  State: GoalsState,
  makeView: (feast, tab) => (tab.isLadder ? new GoalStepsView(feast, tab) : new ListsView(feast, tab)),
});
addKind('game', { State: GameTabState });

gameState.set('cycle', () => {
  // The manager is only looked up, not created, as it needs the design tables, which are missing before the game
  // begins.
  const known = SingletonManager.find(XunHuanManager);
  if (!known) return undefined;
  const lit = allDotsOf(known.feast).filter((id) => known.checkRedPoint(id));
  return { game: known.game?.id, isPlaying: known.isPlaying, lit };
});
