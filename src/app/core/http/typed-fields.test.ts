/*
 * Runs records through `withTypes` with one table of field types and compares the whole result,
 * nested records included.
 */
import { fieldTypes, withTypes } from './typed-fields';

/**
 * `title` isn't listed, so its digits stay text.
 */
const TYPES = fieldTypes({ numbers: ['price', 'kind'], texts: ['picks'], flags: ['open'] });

it.each([
  ['as they are meant', { title: '27066', price: 28, open: false, races: ['-', { kind: 3, picks: '31', open: true }] }],
  ['the other way round', { title: '27066', price: '28', open: '0', races: ['-', { kind: '3', picks: 31, open: '1' }] }],
])('reads fields that a server writes %s', (_, record) => {
  expect(withTypes<object>(record, TYPES)).toEqual({
    title: '27066',
    price: 28,
    open: false,
    races: ['-', { kind: 3, picks: '31', open: true }],
  });
});

// `Number('')` is 0, so the empty text has to be caught before the conversion.
it('takes an empty text for a number that is not there', () => expect(withTypes({ price: '' }, TYPES)).toEqual({ price: undefined }));
