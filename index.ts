import '@/shell/start'
