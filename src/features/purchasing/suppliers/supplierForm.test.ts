import { supplierForm } from './supplierForm';

test.each([
  [{ contact: 'Ulm · 0731 88 · 40' }, 'Ulm', '0731 88 40'],
  [{ contact: 'Ulm' }, 'Ulm', ''],
  [{ contact: 'Ulm · 0731 88', city: 'Neu-Ulm' }, 'Neu-Ulm', ''],
  [{ contact: null, phone: null }, '', ''],
])('%p is in "%s", telephone "%s"', (supplier, city, phone) => {
  expect(supplierForm(supplier)).toMatchObject({ city, phone });
});
