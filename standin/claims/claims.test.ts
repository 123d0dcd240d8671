import { days } from '../daily/days';
import { revisions } from '../parts/revisions';
import { HALL } from '../sample/projects';
import { freshState } from '../state';
import { changeOrders, extraWork } from './changeOrders';

test('the change orders that revisions and days name are there', () => {
  const state = freshState();
  const known = changeOrders(state, HALL).map(({ no }) => no);
  const revised = revisions(state, HALL).flatMap(({ lines }) => lines.flatMap(line => line.nachtrag_ref ?? []));
  expect(known).toEqual(expect.arrayContaining(revised));
  const booked = days(state, HALL).flatMap(({ sub }) => sub || []);
  expect(extraWork(state, HALL).map(({ code }) => code)).toEqual(expect.arrayContaining(booked));
  expect([revised.length, booked.length]).not.toContain(0);
});
