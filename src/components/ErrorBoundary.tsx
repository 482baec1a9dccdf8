import { Component, type ReactNode } from 'react';

interface Props {
  children: ReactNode;
  /** Rendered instead of children that threw; by default, nothing is. */
  fallback?(retry: () => void): ReactNode;
  onError?(retry: () => void): void;
}

/** Catches render errors of its children. React logs them itself. */
export class ErrorBoundary extends Component<Props> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch() {
    this.props.onError?.(this.retry);
  }

  override render() {
    const { children, fallback } = this.props;
    return this.state.hasFailed ? fallback?.(this.retry) : children;
  }

  private retry = () => this.setState({ hasFailed: false });
}
