import { barrow } from './barrow';

export const mill = barrow;
