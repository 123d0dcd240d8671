import PortfolioPage from '../PortfolioPage';
import { SignedIn } from '../testing/SignedIn';

export default () => (
  <SignedIn>
    <PortfolioPage />
  </SignedIn>
);
