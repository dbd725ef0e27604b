import type { Answers } from '../../net/message-proto';

type Player = Answers[1]['players'][number];

declare module '../../core/global-config' {
  interface AccountRole extends Player {}
}
