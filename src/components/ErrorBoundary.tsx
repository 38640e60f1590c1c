import { Component, type ReactNode } from 'react';
import { logError } from '@/core/crashLog';

type ErrorBoundaryProps = {
  children: ReactNode;
  /** What is shown; another one gets another try by itself. */
  subject?: unknown;
  /** Takes the place of what broke, and may try it again. */
  fallback: (retry: () => void) => ReactNode;
};

/** Keeps what breaks while it is drawn from taking the rest of the app with it. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { isBroken: boolean }> {
  static getDerivedStateFromError = () => ({ isBroken: true });

  override state = { isBroken: false };

  retry = () => this.setState({ isBroken: false });

  override componentDidCatch(error: unknown) {
    logError(error);
  }

  override componentDidUpdate({ subject }: ErrorBoundaryProps) {
    if (this.state.isBroken && subject !== this.props.subject) this.retry();
  }

  override render() {
    return this.state.isBroken ? this.props.fallback(this.retry) : this.props.children;
  }
}
