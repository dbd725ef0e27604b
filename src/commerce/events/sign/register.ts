import { addKind } from '../tab-kinds';
import { SignState } from './sign-state';
import { SignView } from './sign-view';

addKind('sign', { State: SignState, makeView: (feast, tab) => new SignView(feast, tab) });
