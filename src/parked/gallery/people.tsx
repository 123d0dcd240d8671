import OlderPeople from '../people/OlderPeople';
import { SignedIn } from '../testing/SignedIn';

export default () => (
  <SignedIn>
    <OlderPeople />
  </SignedIn>
);
