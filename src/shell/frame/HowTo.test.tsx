import { render, screen, userEvent } from '@testing-library/react-native';
import { HowTo } from './HowTo';

test("a page's help unfolds into its points; a page without help shows nothing", async () => {
  const dict = { 'howto.t': 'Nasıl?', 'howto.ncr': '  Önce ölçün.\r\n\n \n Sonra bildirin.' };
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ dict }));
  render(<HowTo k="ncr" />);
  await userEvent.press(await screen.findByRole('button', { name: 'Nasıl?', expanded: false }));
  expect(screen.getAllByText(/\./).map(({ props }) => props.children)).toEqual(['Önce ölçün.', 'Sonra bildirin.']);
  expect(screen.getAllByText('•')).toHaveLength(2);

  screen.rerender(<HowTo k="risks" />);
  expect(screen.toJSON()).toBeNull();
});
