export { useBoxerById, type BoxerSummary } from './fightCard/useBoxerById';
