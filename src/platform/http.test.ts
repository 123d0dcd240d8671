const { default: PhoneForm } = jest.requireActual('react-native/Libraries/Network/FormData');
const { appendFile } = jest.requireActual<typeof import('./http')>('./http');

test("a file arrives under its own name, as from a browser's form", async () => {
  const form = new PhoneForm();
  await appendFile(form, 'files[]', { uri: 'file:///1.pdf', name: 'Çelik "A" listesi.pdf', type: 'application/pdf' });
  const disposition = 'form-data; name="files[]"; filename="Çelik _A_ listesi.pdf"';
  expect(form.getParts()).toEqual([
    expect.objectContaining({
      uri: 'file:///1.pdf',
      headers: { 'content-disposition': disposition, 'content-type': 'application/pdf' },
    }),
  ]);
});
